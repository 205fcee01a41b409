#pragma once

#include <concepts>

#include "engine/draw/Camera.h"
#include "views/DialogManager.h"
#include "views/PermanentViewManager.h"
#include "views/ScreenManager.h"
#include "views/transitions/AnimateTransition.h"
#include "views/transitions/InstantTransition.h"

// The one place through which screens are changed, dialogs opened and closed, and permanent panels shown and hidden.
// What it opens is answered at once; what follows on a transition's end comes in later frames. A dialog is missing only
// when its template is: at the station that may come from a bundle, so there callers ask. The others needn't.
//
//     UIManager::OpenDialog<InfoDialog>(DialogOrderLevel::High)->Initialize(text);
class UIManager {
public:
    static constexpr float SCREEN_SHOW_DURATION = 0.05f;
    static constexpr float DIALOG_SHOW_DURATION = 0.2f;
    using TemplatePtr = BaseManager::TemplatePtr;

    static ::ScreenManager& ScreenManager();
    static ::DialogManager& DialogManager();
    static ::PermanentViewManager& PermanentViewManager();

    // From the moment when the dialogs of the old screen are being closed.
    static bool IsChangingScreen();
    static bool IsLoadingScreen() { return LoadingScreen() != nullptr; }
    static BaseScreen* LoadingScreen();  // the loader screen shown last, while it is there
    static ::Camera* Camera() { return ::Camera::Main(); }

    // None while another one is there.
    template <class S>
    static S* CurrentScreen() {
        return dynamic_cast<S*>(ScreenManager().CurrentScreen());
    }
    // Closes all dialogs, and refuses while another change is under way. A loader screen comes over the current one.
    template <std::derived_from<BaseScreen> S>
    static S* ChangeScreen(const TemplatePtr& from = nullptr, float duration = SCREEN_SHOW_DURATION) {
        if (!PrepareChange()) return nullptr;
        if constexpr (std::derived_from<S, ILoaderScreen>) {
            DropLoadingScreen();
            S* screen = ScreenManager().CreateScreen<S>(from);
            if (screen) ShowLoadingScreen(*screen);
            return screen;
        } else {
            return ScreenManager().ChangeScreen<S, InstantTransition>(duration, duration, from);
        }
    }
    template <class S>
    static S* ForceChangeToScreen(const TemplatePtr& from = nullptr) {
        return ScreenManager().ForceChangeToScreen<S>(from);
    }

    template <class D, class T = AnimateTransition>
    static D* OpenDialog(float duration = DIALOG_SHOW_DURATION) {
        return DialogManager().OpenDialog<D, T>(duration);
    }
    template <class D, class T = AnimateTransition>
    static D* OpenDialog(DialogOrderLevel order, float duration = DIALOG_SHOW_DURATION) {
        return DialogManager().OpenDialog<D, T>(duration, order);
    }
    template <class D, class T = AnimateTransition>
    static D* OpenDialog(const TemplatePtr& from) {
        return DialogManager().OpenDialog<D, T>(DIALOG_SHOW_DURATION, DialogOrderLevel::Average, from);
    }

    template <std::derived_from<TransitionBase> T = AnimateTransition>
    static void CloseDialog(BaseDialog* view, float duration = DIALOG_SHOW_DURATION) {
        DialogManager().CloseDialog<T>(view, duration);
    }
    // The last opened one of that type.
    template <std::derived_from<BaseDialog> D, class T = AnimateTransition>
    static void CloseDialog(float duration = DIALOG_SHOW_DURATION) {
        D* last = nullptr;
        for (BaseDialog* dialog : DialogManager().Dialogs())
            if (auto* found = dynamic_cast<D*>(dialog)) last = found;
        DialogManager().CloseDialog<T>(last, duration);
    }
    static void ForceCloseDialog(BaseDialog* view) { DialogManager().ForceClose(view); }

    template <class V>
    static V* CreatePermanentView(const TemplatePtr& from = nullptr) {
        return PermanentViewManager().CreatePermanentView<V>(from);
    }
    template <class V>
    static V* CreatePermanentView(int order) {
        return PermanentViewManager().CreatePermanentView<V>(nullptr, order);
    }
    // These take the last made one of that type, and answer it, or none.
    template <class V>
    static V* GetPermanentView() {
        return PermanentViewManager().Find<V>();
    }
    template <class V, class T>
    static V* ShowPermanentView(float duration = DIALOG_SHOW_DURATION) {
        V* view = GetPermanentView<V>();
        if (view) ShowPermanentView<T>(*view, duration);
        return view;
    }
    template <class V, class T>
    static V* HidePermanentView(float duration = DIALOG_SHOW_DURATION) {
        V* view = GetPermanentView<V>();
        if (view) HidePermanentView<T>(*view, duration);
        return view;
    }
    template <class T>
    static void ShowPermanentView(BasePermanentView& view, float duration = DIALOG_SHOW_DURATION) {
        PermanentViewManager().ShowView<T>(view, duration);
    }
    template <class T>
    static void HidePermanentView(BasePermanentView& view, float duration = DIALOG_SHOW_DURATION) {
        PermanentViewManager().HideView<T>(view, duration);
    }

private:
    struct Managers;
    static Managers& All();
    static void End();
    static Managers* managers_;
    static const bool kEnds;

    static bool PrepareChange();
    static void DropLoadingScreen();
    static void ShowLoadingScreen(BaseScreen& screen);
};
