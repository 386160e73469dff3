/*
 * Fills rows that set a current value against the coming one. The first row is kept for the power,
 * and the attributes take the rows after it.
 */
#include "features/pets/widgets/SoulAttrItem.h"

#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void SoulAttrItem::Fields(Binder& b) {
  b.Part(texAttrName, "Name");
  b.Part(texAttrValue, "Value");
  b.Part(texAttrUp, "Up");
}

void SoulAttrItem::SetPower(int basicValue, int nextValue) const {
  texAttrValue->SetText(std::to_string(basicValue));
  texAttrUp->SetText(std::to_string(nextValue));
  // The coming value appears only for a real gain: 10 to 12 shows it, 10 to 10 does not.
  ShowPart(texAttrUp, basicValue < nextValue);
}

void SoulAttrPanel::Fields(Binder& b, std::string_view path) { b.EachChild(rows, path, 5); }

void SoulAttrPanel::ShowAttributes(const ItemVO::Attributes& now, const ItemVO::Attributes& next) const {
  // Skips the power row, so attribute 0 lands in rows[1].
  FillCells(std::vector(rows.begin() + 1, rows.end()), static_cast<int>(next.size()), [&](SoulAttrItem& row, int i) {
    const auto& coming = next.at(i);
    // Matched by key, since the two lists need not have the same order.
    const auto had = FirstWhere(now, [&](const auto& attribute) { return attribute.attrKey == coming.attrKey; });
    row.texAttrName->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(coming.attrKey));
    row.SetPower(had.attrValue, coming.attrValue);
  });
}

}  // namespace G
