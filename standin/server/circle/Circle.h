#pragma once

#include <string>

namespace httplib {
struct Request;
}
struct Role;

// What the web service of the friends' circle answers to an action. It keeps what the player posts.
std::string AnswerCircle(const std::string& action, const httplib::Request& request);

int PopularityOf(std::int64_t role);  // by the gifts of its admirers

// For the owner's page.
void KeepGift(Role& owner, const Role& giver, int item, int count);
