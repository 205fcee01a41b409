#pragma once

#include <string>
#include <vector>

#include "backend/FriendsList.h"

// What is asked of everybody.
inline constexpr const char* kFbFields = "fields=first_name,last_name,name,link,installed";

struct FbCurrentUserData : FbUserData {
    std::string firstName;

    static void Fields(auto& field, auto& user) {
        FbUserData::Fields(field, user);
        field("first_name", user.firstName);
    }
};

struct FbPagingData {
    std::string next;  // the whole address of the next page; empty: this is the last one

    static void Fields(auto& field, auto& paging) { field("next", paging.next); }
};

struct FbFriendsListData {
    std::vector<FbUserData> list;
    FbPagingData paging;

    static void Fields(auto& field, auto& page) {
        field("data", page.list);
        field("paging", page.paging);
    }
};
