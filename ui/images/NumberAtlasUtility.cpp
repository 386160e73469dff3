/*
 * Assembles numbers as a row node with one child image per digit or prefix. Each public builder
 * makes the row first and then adds pictures from left to right, so the order of the calls is the
 * order of reading. The sprites load by themselves through ExtendImage, and the row is returned
 * without waiting for them.
 */
#include "ui/images/NumberAtlasUtility.h"

#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "ui/images/ExtendImage.h"

namespace G {

Ref<SceneNode> NumberAtlasUtility::GetAssembledNumberNew(std::string_view altasPath,
                                                         const std::vector<std::string>& prefixs,
                                                         std::string_view numberNamePrefix, std::int64_t number,
                                                         float space) {
  std::string name;
  for (const auto& prefix : prefixs) name += prefix + "_";
  // The row is named after its content: prefixes "a" and "b" with 12 give "a_b_12".
  const auto row = MakeRow(name + std::to_string(number), space);
  // A prefix serves as both node name and sprite name. These pictures catch touches, the digits
  // don't.
  for (const auto& prefix : prefixs) AddPicture(row, prefix, altasPath, prefix, true);
  AddDigits(row, altasPath, numberNamePrefix, number);
  return row;
}

Ref<SceneNode> NumberAtlasUtility::GetNumberWithProgress(std::string_view altasPath, std::string_view numberNamePrefix,
                                                         std::int64_t beforNumber, std::int64_t afterNumber,
                                                         Vector2 pivot, float space) {
  const auto row = MakeRow(std::to_string(beforNumber) + "/" + std::to_string(afterNumber), space);
  row->Rect()->SetPivot(pivot);
  AddDigits(row, altasPath, numberNamePrefix, beforNumber);
  // The stroke between the numbers is a sprite too, named by the number prefix and "_xie".
  AddPicture(row, "/", altasPath, std::string(numberNamePrefix) + "_xie", false);
  AddDigits(row, altasPath, numberNamePrefix, afterNumber);
  return row;
}

void NumberAtlasUtility::SetImagWithNativeSize(const Ref<ExtendImage>& img, std::string_view atlasName,
                                               std::string_view sprName) {
  img->SetSprite(atlasName, sprName, true);
}

Ref<SceneNode> NumberAtlasUtility::MakeRow(std::string_view name, float space) {
  const auto row = SceneNode::Make(name);
  const auto layout = row->Add<RowLayout>();
  layout->alignment = engine::TextAnchor::MiddleCenter;
  // Without this the layout could spread the digits over spare room.
  layout->expandWidth = layout->expandHeight = false;
  layout->spacing = std::max(space, 0.f);  // closer than that, digits would lie on one another
  // Fits the row to its content, so it follows the pictures as they take their native sizes.
  row->Add<SizeFitter>()->SetFits(SizeFitter::Fit::Preferred, SizeFitter::Fit::Preferred);
  return row;
}

void NumberAtlasUtility::AddDigits(const Ref<SceneNode>& row, std::string_view altasPath,
                                   std::string_view numberNamePrefix, std::int64_t number) {
  // Goes through the decimal text, so 105 adds "1", "0" and "5". A minus sign would be looked up
  // as a sprite as well, hence numbers from 0 up.
  for (const char digit : std::to_string(number)) {
    AddPicture(row, {&digit, 1}, altasPath, std::string(numberNamePrefix) + digit, false);
  }
}

void NumberAtlasUtility::AddPicture(const Ref<SceneNode>& row, std::string_view name, std::string_view altasPath,
                                    std::string_view sprite, bool catchesTouches) {
  const auto image = SceneNode::Make(name, row)->Add<ExtendImage>();
  image->catchesTouches = catchesTouches;
  image->SetSprite(altasPath, sprite, true);
}

}  // namespace G
