/*
 * Holds the strings by which code addresses animation states and controller parameters, so that
 * they are spelled in one place.
 */
#pragma once

namespace G {

// Names of animation states and of parameters of their controllers.
struct AnimationType {
  static constexpr char Idle[] = "Idle";
  static constexpr char Idle2[] = "Idle2";
  static constexpr char Die[] = "Die";
  // The constants end in `_UP` but their values in "_Up"; the case of the value is what counts in
  // a comparison.
  static constexpr char Jump1_UP[] = "Jump1_Up";
  static constexpr char Jump2_UP[] = "Jump2_Up";
  static constexpr char Jump3_UP[] = "Jump3_Up";
  static constexpr char Jump4_UP[] = "Jump4_Up";
  static constexpr char Jump1_Down[] = "Jump1_Down";
  static constexpr char Jump2_Down[] = "Jump2_Down";
  static constexpr char Jump3_Down[] = "Jump3_Down";
  static constexpr char Jump4_Down[] = "Jump4_Down";
  // The value lacks the "Jump_" of the constant's name.
  static constexpr char Jump_Cushion[] = "Cushion";
  // From here on the constants name parameters, and their prefix is not part of the value.
  static constexpr char PARAMETERS_MOVESUBTYPE[] = "MoveSubType";
  static constexpr char PARAMETERS_CHUCHANG[] = "chuchang";
  static constexpr char PARAMETERS_JUMPNUM[] = "JumpNum";
  static constexpr char PARAMETERS_JUMPDOWN[] = "JumpDown";
  static constexpr char PARAMETERS_JUMPCUSHION[] = "JumpCushion";
  static constexpr char PARAMETERS_CUSHIONTO[] = "CushionTo";
  static constexpr char PARAMETERS_RIDINGIDLE[] = "RidingIdle";
  static constexpr char PARAMETERS_RIDINGRUN[] = "RidingRun";
  static constexpr char PARAMETERS_RIDINGSPECIALIDLE[] = "RidingSpecialIdle";
  static constexpr char PARAMETERS_RIDINGTYPE[] = "RidingType";
  // The values for the horse drop "HORSE", so this one equals the state `Idle` above, while the
  // rider's keep "Riding".
  static constexpr char PARAMETERS_HORSEIDLE[] = "Idle";
  static constexpr char PARAMETERS_HORSERUN[] = "Run";
  static constexpr char PARAMETERS_HORSESPECIALIDLE[] = "SpecialIdle";
};

}  // namespace G
