#pragma once

#include "views/BaseView.h"

// Fills the window. One at a time.
class BaseScreen : public BaseView {};

template <class T>
class DataContextScreen : public DataContextView<T, BaseScreen> {};

// Marks a screen that covers the current one, ends that itself, and brings up the next by ForceChangeToScreen.
class ILoaderScreen {};
