#pragma once

#include <array>

namespace G {

// The numbers that tune running, riding and jumping.
struct MMOSetting {
  static constexpr float SPEED_RUN = 5, SPEED_RUNFAST = 10, SPEED_HORSE = 8;
  static constexpr float H = -40, G = -10;  // gravity while rising, and while falling
  static constexpr int RESID_YANCHEN_HORSE = 90051, RESID_YANCHEN_PEOPLE = 90052;  // dust
  static constexpr int FOOTSTEP_SOUND = 80066, HORSEFOOTSTEP_SOUND = 110015;

  // For the first to the fourth jump of a chain.
  using JumpValues = std::array<float, 4>;
  using JumpEffects = std::array<int, 4>;
  static constexpr JumpValues ROLE_JUMP_ARRAY{20, 20, 20, 20};  // upward speed at the start
  static constexpr JumpValues ROLE_JUMP_SPEED{6, 6, 10, 16};    // forward speed
  static constexpr JumpValues ROLE_JUMP_ENDTIME_XS{0.6f, 0.8f, 1.2f, 1};
  static constexpr JumpValues ROLE_JUMP_ENDTIME_SL{0.6f, 0.8f, 1.2f, 1};
  static constexpr JumpValues ROLE_JUMP_ENDTIME_QC{0.6f, 0.8f, 1.2f, 1};
  static constexpr JumpValues ROLE_JUMP_ENDTIME_EM{0.5f, 0.7f, 1.25f, 1};
  static constexpr JumpValues ROLE_JUMP_ENDTIME_WD{0.5f, 0.7f, 0.9f, 1};
  static constexpr JumpEffects ROLE_JUMP_EFFECT_XS{150035, 150036, 150037, 150038};
  static constexpr JumpEffects ROLE_JUMP_EFFECT_TM{151108, 151109, 151110, 151111};
  static constexpr JumpEffects ROLE_JUMP_EFFECT_SL{150022, 150023, 150024, 150025};
  static constexpr JumpEffects ROLE_JUMP_EFFECT_QC{150075, 150076, 150077, 150078};
  static constexpr JumpEffects ROLE_JUMP_EFFECT_EM{150028, 150029, 150030, 150031};
  static constexpr JumpEffects ROLE_JUMP_EFFECT_WD{150066, 150067, 150068, 150069};

  // For the clans 1 to 6.
  static constexpr std::array ROLE_JUMP_EFFECT_TRAIL{150039, 151112, 150079, 150026, 150032, 150070};
  static constexpr std::array ROLE_JUMP3_EFFECT_FOLLOW{150041, 151114, 150081, 150042, 150034, 150072};
  static constexpr std::array ROLE_JUMP4_EFFECT_FOLLOW{150040, 151113, 150080, 150027, 150033, 150071};
};

}  // namespace G
