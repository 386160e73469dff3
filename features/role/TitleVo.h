#pragma once

#include "util/Names.h"

namespace G {

struct TitelPo;

enum class TitleQuality { White = 1, Green, Blue, Gold, violet };

// A title that was granted to a role.
struct TitleVo {
  int id = 0;  // of the grant: this is what a role wears
  std::int64_t roleId = 0;
  int titleId = 0;  // of the row
  int quality = 0;
  int checkNew = 0;  // above 0 until the player has seen it
  std::int64_t createTime = 0, limitTime = 0;
  std::string titleName;
  std::int64_t power = 0;
  std::string dyncTitleName;  // made by the server; the list of owned titles lacks it

  Row<TitelPo> GetPO() const;
  static std::string GetTitleName(const TitleVo& vo);  // empty without a row
  static std::string GetTitleName(Row<TitelPo> po);
  static bool IsNamedByServer(const TitelPo& po);
};

}  // namespace G
