#pragma once

#include <future>
#include <memory>
#include <optional>
#include <string>

#include "engine/draw/Pixels.h"

struct SDL_Texture;

// A page for the graphics card. It goes there when it is first drawn, and again after the window was closed and opened:
// so it can be made, changed and measured without a window. Files are read and decoded beside the game, which goes on
// meanwhile, and go to the card in pieces; until a page is there, what lies on it is left out. So that this isn't seen,
// they go there when their turn comes, too.
class Texture {
public:
    static std::shared_ptr<Texture> FromPixels(Pixels pixels);
    // Its size is known beforehand.
    static std::shared_ptr<Texture> FromFile(std::string path, int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width_; }
    int Height() const { return height_; }
    static size_t Count();  // of all, on the card or not

    // Replaces a part whose upper left corner is at (x, y). Only for textures made from pixels.
    void Change(int x, int y, const Pixels& part);

private:
    Texture(int width, int height);
    enum class Arrival { Soon, Now };            // Now: waits for files
    void Ask() const;                            // begins to read
    SDL_Texture* OnCard(Arrival arrival) const;  // none while it isn't there, or can't be had, which is logged once
    bool IsOnCard() const { return (onCard_ || failed_) && changedTo_ <= changedFrom_; }  // as it is now
    bool TakePixels(Arrival arrival) const;
    void MakeOnCard() const;
    static void LoadAhead();  // a piece of the next file that hasn't been drawn yet
    static void LeaveCard();  // all of them, before the window goes

    const int width_;
    const int height_;
    std::string file_;
    mutable Pixels pixels_;  // of a file only until they are on the card
    mutable std::future<std::optional<Pixels>> reading_;
    mutable SDL_Texture* onCard_ = nullptr;
    mutable int changedFrom_ = 0;  // rows that the card doesn't have yet
    mutable int changedTo_ = 0;
    mutable bool failed_ = false;

    friend class Drawing;
    friend class Brush;
};
