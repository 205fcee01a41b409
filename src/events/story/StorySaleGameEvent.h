#pragma once

#include <array>
#include <string>

#include "engine/draw/Picture.h"
#include "events/IGameEvent.h"

class StorySaleGameEventDialog;

// A story in pictures, whose parts are uncovered by buying packs. Its pictures come from the content server; until they
// are there, nobody sees anything of the sale.
class StorySaleGameEvent : public GameEventOf<StorySaleGameEventModel, StorySaleGameEventProgress> {
public:
    enum StorySaleImageType { DECOR, SIDE_DECOR, ICON, IMAGE };

    using GameEventOf::GameEventOf;

    void Init() override;
    void Update() override;
    void EndEvent() override;
    void Dispose() override;
    void ClearDialogs() override;

    bool IsActive() const;
    TimeSpan TimeSpanToEnd() const;
    const PicturePtr& GetPicture(StorySaleImageType type) const { return pictures_[type]; }  // none until it has come
    StorySaleGameEventDialog* OpenGameEventWelcomeDialog();

    void PartTapped(StorySaleProgressParts part) { Progress().PartTapped(part); }
    void PartBought(StorySaleProgressParts part);

private:
    static constexpr int kPictures = 4;

    void TryShowEventDialog();
    bool IsWelcomeDue() const { return IsActive() && !Progress().showedWelcome; }
    const std::string& NameOf(int picture) const;
    bool IsReady() const;
    void TryLoad();
    void OnRead();
    void Download(int picture);

    std::array<PicturePtr, kPictures> pictures_;
    bool isLoading_ = false;
    int read_ = 0;
    Subscriptions subscriptions_;
};
