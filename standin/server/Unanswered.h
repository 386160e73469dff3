#pragma once

// Whether nobody answers the request yet, and everybody knows. Any other without an answer fails ./run.
bool IsUnanswered(int request);
