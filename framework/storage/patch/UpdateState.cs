/*
 * Numbers the states of an asset update from 0 to 7.
 */
namespace Ostrel.Core.Patch;

public enum UpdateState
{
    UNCHECKED = 0,
    DOWNLOADING_VERSION = 1,
    DOWNLOADING_MANIFEST = 2,
    NEED_UPDATE = 3,
    UPDATING = 4,
    UP_TO_DATE = 5,
    FAIL_TO_UPDATE = 6,
    NEED_FORCE_UPDATE = 7,
}
