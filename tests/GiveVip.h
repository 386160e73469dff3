#pragma once

// As the server sends it, in a `GameTest`. What the levels grant stands in content/tables/recharge/Vip.json.
void GiveVip(int level);
