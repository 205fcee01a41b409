#pragma once

#include "views/BaseView.h"

// A panel that outlives screens: it is shown and hidden any number of times.
class BasePermanentView : public BaseView {
public:
    void ViewCreated();  // these two are called by the permanent-view manager
    void ViewDestroyed() { OnViewDestroyed(); }

protected:
    virtual void OnViewCreated() {}
    virtual void OnViewDestroyed() {}
};
