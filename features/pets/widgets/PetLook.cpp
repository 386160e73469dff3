/*
 * Turns a pet's quality, icon, level and the team's power into sprites and texts.
 */
#include "features/pets/widgets/PetLook.h"

#include "features/pets/PetProxy.h"
#include "ui/Widgets.h"

namespace G {

static void ShowPetQuality(const Ref<ExtendImage>& image, const auto& mark, bool native) {
  image->SetSprite("PetQuality", Format("pet_touxiangkuang_pinzhi_{0}", mark), native);
}

void PetLook::Frame(const Ref<ExtendImage>& image, const Pet& pet) {
  static constexpr std::array kLetters{"B", "A", "S", "SS", "SSS"};
  // Counts from B: B gives 0 and "B", the value one higher gives 1 and "A". A quality outside the
  // five letters leaves the image unchanged.
  const int index = static_cast<int>(pet.quality) - static_cast<int>(PetQuality::B);
  if (index >= 0 && index < std::ssize(kLetters)) ShowPetQuality(image, kLetters.at(index), true);
}

void PetLook::Head(const Ref<ExtendImage>& head, const Ref<ExtendImage>& circle, const Pet& pet) {
  head->SetSprite(PetProxy::PET_ATLAS, pet.icon);
  // The circle takes the quality as a number, not as Frame's letters: 3 gives
  // pet_touxiangkuang_pinzhi_3.
  ShowPetQuality(circle, static_cast<int>(pet.quality), false);
}

std::string PetLook::Level(int level) { return Localized(21801766, level); }

std::string PetLook::TeamPower() {
  return std::to_string(PetProxy::Instance().TeamPower() + PetProxy::getHandbookPowerNow());
}

}  // namespace G
