#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "views/BaseDialog.h"
#include "views/dialogs/NativeDialogButton.h"

class TMP_ClickableText;

struct NativeDialogData {
    NativeDialogButtonData okButton;                 // with its caption as it is shown
    std::vector<std::function<void()>> linkActions;  // of the privacy policy, and of the second link
};

// Asks to accept the privacy policy. The player can't leave without an answer.
class NativeDialogPP : public DataContextDialog<NativeDialogData> {
public:
    static constexpr const char* LINK_ID = "pp_link_id";
    static constexpr const char* REVOKE_ID = "gdpr_revoke_id";

    Ref<TMP_ClickableText> ppLinkText;
    Ref<SceneObject> buttonsContainer;
    std::shared_ptr<Template> buttonPrefab;

protected:
    // Keys of the text, and of what its second link says; that one may be missing.
    explicit NativeDialogPP(std::string textKey, std::string secondLinkKey = "");
    void OnInitialize() override;

public:
    NativeDialogPP() : NativeDialogPP("Important_desc") {}

private:
    std::string TextWithLinks() const;
    void FollowLink(const std::string& id);

    std::string textKey_;
    std::string secondLinkKey_;
};

// The policy has changed.
class NativeDialogPPU : public NativeDialogPP {
public:
    NativeDialogPPU() : NativeDialogPP("Important_update_desc") {}
};

// Lets the player take back a consent.
class NativeDialogPS : public NativeDialogPP {
public:
    NativeDialogPS() : NativeDialogPP("Change_consent_desc", "txt_revoke") {}
};

// Asks for advertisements that suit the player.
class NativeConsentDialog : public NativeDialogPP {
public:
    NativeConsentDialog() : NativeDialogPP("Pers_Ads_desc", "txt_get_less_rel_ads") {}
};
