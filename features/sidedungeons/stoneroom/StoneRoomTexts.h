#pragma once

#include <string>

#include "config/records/StoneroomPo.h"

namespace G {

inline constexpr char kStoneRoomTitles[] = "StoneRoomTitle";

// "生命:  +200", with the sign as the place writes it.
std::string StoneRoomAttribute(const AwardVo& attribute, std::string_view plus);
std::string StoneRoomAttributes(const std::vector<AwardVo>& attributes, std::string_view plus);

}  // namespace G
