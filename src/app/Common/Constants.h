#pragma once

// Every named constant that the screens share.
#include "app/Common/Constants/Attributes.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/Colors.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/Moments.h"
#include "app/Common/Constants/Results.h"
