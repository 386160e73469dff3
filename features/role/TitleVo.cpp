/*
 * Finds the table row of a title and picks the name to show, which for some gain conditions is
 * made by the server.
 */
#include "features/role/TitleVo.h"

#include "config/records/TitelPo.h"

namespace G {

Row<TitelPo> TitleVo::GetPO() const { return Find<TitelPo>(titleId); }

std::string TitleVo::GetTitleName(const TitleVo& vo) {
  const auto po = vo.GetPO();
  if (!po) return "";
  return IsNamedByServer(*po) ? vo.dyncTitleName : po->name().Text();
}

std::string TitleVo::GetTitleName(Row<TitelPo> po) {
  // Without a grant there is no server-made name, so the row's description takes its place.
  return (IsNamedByServer(*po) ? po->descrip() : po->name()).Text();
}

bool TitleVo::IsNamedByServer(const TitelPo& po) {
  static constexpr int conditions[] = {7, 9, 11};
  return std::ranges::count(conditions, po.gainCondition) > 0;
}

}  // namespace G
