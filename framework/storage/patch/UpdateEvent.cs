namespace Ostrel.Core.Patch;

/// <param name="AssetName">Only with <see cref="EventCode.ASSET_UPDATED"/>.</param>
/// <param name="PercentByFile">From 0 to 1; like the next two, only with <see cref="EventCode.UPDATE_PROGRESSION"/>.</param>
/// <param name="Percent">From 0 to 1, by bytes.</param>
public sealed record UpdateEvent(
    UpdateEvent.EventCode Code,
    string AssetName = "",
    float PercentByFile = 0,
    float Percent = 0,
    ulong DownloadedSize = 0
)
{
    public enum EventCode
    {
        ERROR_NO_LOCAL_MANIFEST = 0,
        ERROR_DOWNLOAD_VERSION = 1,
        ERROR_PARSE_VERSION = 2,
        ERROR_DOWNLOAD_MANIFEST = 3,
        ERROR_PARSE_MANIFEST = 4,
        NEW_ASSETS_VERSION_FOUND = 5,
        NEW_GAME_VERSION_FOUND = 6,
        ALREADY_UP_TO_DATE = 7,
        UPDATE_PROGRESSION = 8,
        ASSET_UPDATED = 9,
        ERROR_DOWNLOAD_FAILED = 10,
        UPDATE_FINISHED = 11,
        UPDATE_FAILED = 12,
        HASH_START = 13,
        HASH_PROGRESSION = 14,
        ERROR_HASH_VALIDATION_FAILED = 15,
    }
}
