#pragma once

#include "standin/server/People.h"

// A letter, with gifts as "item|count,item|count".
void Post(Role& receiver, const std::string& title, const std::string& content, const std::string& gifts = {});
