/*
 * Reads the player's friends page by page and hands them over in one list, sends invitations and
 * builds photo addresses. GetFriendList starts a load, LoadPage follows the next addresses one
 * after another, and Finish delivers whatever has been gathered.
 */
#include "social/facebook/FbFriendsProvider.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <utility>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "social/facebook/FbConfig.h"
#include "social/facebook/SocialNetwork.h"

namespace {

constexpr int kFriendsLimit = 50;  // on a page
constexpr int kPhotoSize = 100;

// Paging gives whole addresses, but the network takes paths. With a root of "R/",
// "R//me/friends?after=3" becomes "/me/friends?after=3"; a path without the root stays as it is.
std::string PathOf(const std::string& address) {
    const std::string& root = FbConfig::Instance().apiPath;
    return !root.empty() && address.starts_with(root) ? address.substr(root.size()) : address;
}

}  // namespace

void FbFriendsProvider::GetFriendList(Friends callback) {
    callback_ = std::move(callback);
    gathered_.clear();
    // Makes answers to an earlier load stale; its callback has been replaced above and is never
    // called.
    ++load_;
    LoadPage(fmt::format("/me/friends?{}&limit={}", kFbFields, kFriendsLimit));
}

void FbFriendsProvider::LoadPage(const std::string& address) {
    network_.Get(PathOf(address), [self = Ref(this), load = load_](const SocialAnswer& answer) {
        if (!self || load != self->load_) return;
        FbFriendsListData page;
        // A failed page ends the load without losing the earlier ones: if the third of three pages
        // fails after two of 50, the callback gets 100 friends.
        if (!answer.IsSuccess() || !ReadJson(answer.text, page)) return self->Finish();
        self->gathered_.insert(self->gathered_.end(), page.list.begin(), page.list.end());
        if (page.paging.next.empty()) return self->Finish();
        self->LoadPage(page.paging.next);
    });
}

void FbFriendsProvider::Finish() {
    // Both members are emptied before the callback runs, so it may call GetFriendList again
    // without this load disturbing the new one.
    auto callback = std::exchange(callback_, nullptr);
    callback(std::exchange(gathered_, {}));
}

void FbFriendsProvider::Invite(const std::string& message,
                               std::function<void(const std::vector<std::string>&)> invited) const {
    network_.Invite(message, [invited = std::move(invited)](const SocialAnswer& answer) {
        if (answer.isCancelled) return Log::Info("Invited friends Canceled");
        if (!answer.error.empty()) return Log::Info("Invited friends Error = {}", answer.error);
        Log::Info("Invited friends = {}", fmt::join(answer.recipients, " "));
        if (!answer.recipients.empty()) invited(answer.recipients);
    });
}

std::string FbFriendsProvider::GetPhotoLink(const std::string& userId) {
    return fmt::format("{0}{1}/picture?width={2}&height={2}", FbConfig::Instance().apiPath, Http::Escape(userId),
                       kPhotoSize);
}
