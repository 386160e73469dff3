#pragma once

namespace G {

// Whose levels a suit counts. It opens the window of suits.
enum class EnhancementSuitKind { Skills = 1, Equipment = 2 };

}  // namespace G
