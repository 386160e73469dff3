#pragma once

namespace G {

struct AutoFindVo;

// The hero sets out where a window leads him, and follows no errand any more. When he can't, it goes on.
void WalkFromWindow(AutoFindVo way);

}  // namespace G
