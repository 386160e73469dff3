#pragma once

namespace G {

// The books that a host wants on the parcel page: "SHOW_WUXUE_PARCEL_VIEW" brings `ListOf(kind, page)`.
enum class WuXueParcelKind { Inner = 0, Outer = 1 };

}  // namespace G
