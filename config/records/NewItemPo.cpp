/*
 * Derives what an item row does not hold ready-made: description, coloured name, subtype label,
 * attributes and drops. The text methods build their result on each call, while the parsed lists
 * go through Lazy members and are returned by reference.
 */
#include "config/records/NewItemPo.h"

#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/AttributePo.h"
#include "ui/helpers/KitLite.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

Str NewItemPo::descrip() const {
  const Str description = KLocalization::GetLocalString(descripId);
  std::string lines = text::WithLineBreaks(description.Text());
  if (static_cast<CommonEnum::ItemType>(type) != CommonEnum::ItemType::Equipment) {
    // Hands back the original Str when it is None, so callers can still tell a missing text from
    // an empty one.
    return description.None() ? description : Str(lines);
  }
  const auto attributes = StringUtil::GetIdNumberVoList(atbExp);
  if (!attributes) return lines;
  for (const auto& attribute : attributes) {
    const auto record = Find<AttributePo>(attribute->id);
    // An attribute without a record still gets its line, with an empty name before the number.
    lines += Format("\n{0}：{1}", record ? record->name() : Str(), attribute->num);
  }
  return lines;
}

static Ptr<IdValueVO<int, int>> NewItemPair(Cell text) {
  // An empty cell gives a null pointer, so callers of both gem getters must check before use.
  return text.Empty() ? nullptr : New<IdValueVO<int, int>>(ReadEntry<IdValueVO<int, int>>(text));
}
const Ptr<IdValueVO<int, int>>& NewItemPo::gemAtb1List() const {
  return gemAtb1List_.Get([this] { return NewItemPair(gemAtb1); });
}
const Ptr<IdValueVO<int, int>>& NewItemPo::gemAtb2List() const {
  return gemAtb2List_.Get([this] { return NewItemPair(gemAtb2); });
}

std::string NewItemPo::GetLegendLevel() const { return KitLite::GetLevelString(lv, false); }

std::string_view NewItemPo::GetQualityHexColor() const {
  const std::string_view color = ColorUtil::GetQualityColorInBlackBG(quality);
  // Drops leading # signs, so "#FF0000" becomes "FF0000". For an empty string find_first_not_of
  // returns npos, and the min keeps substr from throwing.
  return color.substr(std::min(color.find_first_not_of('#'), color.size()));
}

std::string NewItemPo::GetQualityHexColorName(std::string_view addvalue) const {
  const std::string_view color = ColorTool::getColor(quality);
  // Without a colour the whole result is empty, name and addvalue included.
  return color.empty() ? "" : Format("<color=#{0}>{1}{2}</color>", color, name(), addvalue);
}

Str NewItemPo::GetItemSubTypeInfo() const {
  const auto kind = static_cast<CommonEnum::ItemType>(type);
  const bool prop = kind == CommonEnum::ItemType::Prop;
  // Prop subtypes 1 to 45 map to text ids 22500694 to 22500738; 99 takes the next id, 22500739.
  if (prop && subType >= 1 && subType <= 45) return KLocalization::GetLocalString(22500693 + subType);
  if (prop && subType == 99) return KLocalization::GetLocalString(22500739);
  // Equipment subtypes 1 to 8 map to 22500686 to 22500693, just below the prop range.
  if (kind == CommonEnum::ItemType::Equipment && subType >= 1 && subType <= 8) {
    return KLocalization::GetLocalString(22500685 + subType);
  }
  return "";
}

const AttributeMap& NewItemPo::DicAttributes() const {
  return dicAttributes_.Get([this] {
    AttributeMap attributes;
    if (atbExp.Empty()) return attributes;
    for (const auto& pair : StringUtil::SplitToList1(atbExp)) {
      if (pair.size() < 2) continue;
      const int attribute = text::Int(pair[0], 0), value = text::Int(pair[1], 0);
      // A negative id or value is logged and only that pair is dropped; pairs that are not
      // inner-art attributes are left out without a log.
      if (attribute < 0 || value < 0) {
        DebugUtil::log(Format("[NewItemPo]: SetAttributes  itemId:{0}+FieldName: atbExp", id), DebugUtil::INFO);
      } else if (IsInnerArtAttribute(attribute)) {
        attributes.Set(attribute, value);
      }
    }
    return attributes;
  });
}

const std::vector<int>& NewItemPo::RecommendCollocationList() const {
  return recommendCollocationList_.Get([this] { return text::Ints(recommendedCollocation, '|', text::Bad::Skip); });
}

const List<AwardVo>& NewItemPo::ItemDropList() const {
  return itemDropList_.Get([this] {
    if (itemDrop.Empty()) return List<AwardVo>();
    std::vector<AwardVo> awards;
    for (const auto& pair : StringUtil::SplitToList1(itemDrop)) {
      // The amount is read as a long, unlike the id, and an entry with no second part is skipped.
      if (pair.size() > 1) awards.push_back({text::Int(pair[0], 0), text::Long(pair[1], 0)});
    }
    return List<AwardVo>(awards);
  });
}

}  // namespace G
