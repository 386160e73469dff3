/*
 * Lets KitLite format the level and chooses between two plate sprites by KitLite::IsLevelOver.
 */
#include "features/teams/widgets/TeamLevelLook.h"

#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"

namespace G {

void ShowTeamLevel(const Ref<Text>& label, const Ref<Image>& plate, int level, bool nativeSize) {
  label->SetText(KitLite::GetLevelString(level, true));
  ShowSprite(plate, "TeamState", KitLite::IsLevelOver(level) ? "levelcbg" : "levelcirclebg", nativeSize);
}

}  // namespace G
