#include "ui/widgets/Claim.h"

#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void ShowClaim(Claim state, const ClaimParts& parts) {
  ShowPart(parts.mark, state == Claim::Taken);
  ShowPart(parts.dot, state == Claim::Ready);
  if (!parts.button) return;
  if (!parts.keepsButton) ShowPart(parts.button, state != Claim::Taken);
  NADUtils::SetButtonGray(parts.button, state == Claim::NotYet, false);
}

void EnableButton(const Ref<Button>& button, bool enabled) {
  button->interactable = enabled;
  NADUtils::SetButtonGray(button, !enabled, false);
}

}  // namespace G
