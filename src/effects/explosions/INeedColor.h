#pragma once

// An explosion that is about one colour.
class INeedColor {
public:
    virtual ~INeedColor() = default;

    virtual void SetColor(int color) = 0;
    virtual int Color() const = 0;
};
