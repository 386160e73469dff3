/*
 * Builds the texts and attribute sums shown for an art, either from an owned book or from a bare
 * item row. A book brings its own levels, while a bare item takes its skill and study level from
 * its useValue fields, and both ways end in the same two effect writers. Nothing is stored: rows
 * are looked up on each call, and an effect without a row becomes an empty string.
 */
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/WuXueStudyPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/martial/WuXueProxy.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

std::string WuXueProxy::GetMaetialEffectDes(const Book& vo) {
  if (vo->skillPo) return GetWaiGongEffectDes(vo->skillPo, vo->studyLv);
  return GetNeiGongEffectDes(At1(vo->passiveSkillPos, 1, nullptr));
}

std::string WuXueProxy::GetMaetialEffectDes(Row<NewItemPo> po) const {
  if (po->subType == CommonEnum::PropSubType::WaiGongWuXue) return GetWaiGongMaetialEffectDes(po);
  if (po->subType == CommonEnum::PropSubType::NeiGongWuXue) return GetNeiGongMaetialEffectDes(po);
  return {};
}

std::string WuXueProxy::GetWaiGongMaetialEffectDes(Row<NewItemPo> po) const {
  return GetWaiGongEffectDes(SkillAt(po, po->useValue2), po->useValue3);
}

std::string WuXueProxy::GetNeiGongMaetialEffectDes(Row<NewItemPo> po) const {
  return GetNeiGongEffectDes(At1(PassiveSkillsAt(po, po->useValue2), 1, nullptr));
}

std::string WuXueProxy::GetWaiGongEffectDes(Row<NewSkillPo> skillPo, int studyLv) {
  return skillPo ? SkillProxy::Describe(skillPo, studyLv, SkillProxy::HealShare::Grows) : "";
}

std::string WuXueProxy::GetNeiGongEffectDes(Row<PassiveSkillPo> po) { return po ? po->descrip().Text() : ""; }

std::string WuXueProxy::StudyLevelText(int studyLv) {
  const auto row = Find<WuXueStudyPo>(studyLv);
  return std::to_string(row ? row->level : 0) + KLocalization::GetLocalString(19910113).Text();
}

WuXueProxy::Attributes WuXueProxy::GetRepairAttribute(const Book& vo) const {
  return GetRepairAttribute(vo->po, vo->studyLv, vo->UnderstandLv);
}

// Adds up to three parts per attribute: the item's own value, the study row's and the
// understanding row's. With 100, 20 and 5 the sum is 125; a level below 1 or a missing row adds
// nothing.
WuXueProxy::Attributes WuXueProxy::GetRepairAttribute(Row<NewItemPo> itemPo, int studyLv, int understandLv) const {
  const auto study = studyLv < 1 ? nullptr : Find<WuXueStudyPo>(studyLv);
  const auto understanding = understandLv < 1 ? nullptr : UnderstandRow(itemPo->baseId, understandLv);
  Attributes sums;
  for (const int id : kAttributeIds) {
    // Must be read before Add makes sums longer. The understanding values go by place in
    // kAttributeIds, not by id, and the first id has place 0.
    const std::size_t place = sums.size();
    int& sum = sums.Add(id, itemPo->DicAttributes().At(id));
    if (study) sum += study->DicAttributes().At(id);
    if (understanding) sum += understanding->Attributes().at(place);
  }
  return sums;
}

WuXueProxy::Attributes WuXueProxy::GetNextLevelRepairAttribute(int studyLv) {
  // The last row has no next one to compare with: of 10 rows, levels 1 to 8 give gains. Both rows
  // are then used unchecked, so the levels of the table must have no gaps.
  if (studyLv < 1 || studyLv >= std::ssize(All<WuXueStudyPo>()) - 1) return {};
  const auto& now = Find<WuXueStudyPo>(studyLv)->DicAttributes();
  const auto& next = Find<WuXueStudyPo>(studyLv + 1)->DicAttributes();
  Attributes gains;
  for (const int id : kAttributeIds) gains.Add(id, next.At(id) - now.At(id));
  return gains;
}

std::vector<WuXueStarAttribute> WuXueProxy::GetStarAttributes(int wuXueId, int understandLv) const {
  using enum WuXueStarAttribute::State;
  std::vector<WuXueStarAttribute> stars;
  for (const auto& [level, row] : UnderstandRows(Find<NewItemPo>(wuXueId)->baseId)) {
    const Str description = row->WuXueUnderstandDes();
    if (description.Empty()) continue;
    // At understanding 3, rows 1 to 3 are Reached, 4 is Next and higher ones are Later. Rows
    // without a text were skipped above, so there may be no Next at all.
    stars.push_back({level <= understandLv ? Reached : level == understandLv + 1 ? Next : Later, description.Text()});
  }
  return stars;
}

std::vector<std::string> WuXueProxy::GetStarAttributeStr(int wuXueId, int understandLv) const {
  // Level 1 gives an empty list even if its row has a text, unlike in GetWuXueUnderstandPo.
  if (understandLv < 2) return {};
  std::vector<std::string> reached;
  for (auto& star : GetStarAttributes(wuXueId, understandLv)) {
    if (star.state == WuXueStarAttribute::State::Reached) reached.push_back(std::move(star.desc));
  }
  return reached;
}

std::string WuXueProxy::GetNextStarAttributeStrDes(int wuxueId, int understandLv) const {
  // Reads the row of the given level itself: 3 gives the text of row 3, not of row 4.
  const auto row = UnderstandRow(Find<NewItemPo>(wuxueId)->baseId, understandLv);
  return row ? row->WuXueUnderstandDes().Text() : "";
}

std::vector<Row<WuXueUnderstandPo>> WuXueProxy::GetWuXueUnderstandPo(const Book& vo) const {
  if (vo->UnderstandLv < 1) return {};
  std::vector<Row<WuXueUnderstandPo>> reached;
  for (const auto& [level, row] : UnderstandRows(vo->baseWuXueId)) {
    if (level <= vo->UnderstandLv && !row->WuXueUnderstandDes().Empty()) reached.push_back(row);
  }
  return reached;
}

std::string WuXueProxy::UnderstandLevelToQuality(int level) const {
  constexpr int kReferenceArt = 281001;  // all arts rise alike
  const auto row = UnderstandRow(kReferenceArt, level);
  // The quality goes up by one before it is named: quality 3 with star level 2 gives the name of
  // quality 4 followed by 2.
  return row ? Format("{0}{1}", ColorUtil::GetQualityDescByItemQuality(row->quality + 1), row->starlevel) : "";
}

}  // namespace G
