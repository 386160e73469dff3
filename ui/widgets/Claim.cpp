/*
 * Turns the state of a reward into what its mark, dot and button show.
 */
#include "ui/widgets/Claim.h"

#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void ShowClaim(Claim state, const ClaimParts& parts) {
  ShowPart(parts.mark, state == Claim::Taken);
  ShowPart(parts.dot, state == Claim::Ready);
  if (!parts.button) return;
  // A button that is kept stays visible after the reward is taken, and isn't grey then.
  if (!parts.keepsButton) ShowPart(parts.button, state != Claim::Taken);
  SetGrey(parts.button, state == Claim::NotYet);
}

void EnableButton(const Ref<Button>& button, bool enabled) {
  button->interactable = enabled;
  SetGrey(button, !enabled);
}

}  // namespace G
