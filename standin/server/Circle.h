#pragma once

#include <string>

namespace httplib {
struct Request;
}

// What the web service of the friends' circle answers to an action. It keeps what the player posts.
std::string AnswerCircle(const std::string& action, const httplib::Request& request);
