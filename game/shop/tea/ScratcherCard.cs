using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A scratch card. One cell may be scratched in each active period; active periods and pauses alternate until it is used up.</summary>
public sealed class ScratcherCard
{
    /// <summary>The prize under each cell, by its box id.</summary>
    public List<int> CardList { get; init; } = [];

    /// <summary>The energy that each scratched cell gave.</summary>
    public Dictionary<int, int> OpenCard { get; init; } = [];
    public EmActionShopCardStatus Status { get; set; }

    /// <summary>When the present status began; 0 for a player's first card, which waits for ever.</summary>
    public long ContinueTime { get; set; }

    public bool IsActive => Status == EmActionShopCardStatus.Active;

    /// <summary>Whether the status ends by itself, at <see cref="EndTime"/>.</summary>
    public bool IsTimed => ContinueTime > 0 && (IsActive || Status == EmActionShopCardStatus.Cooldown);
    public long EndTime => ContinueTime + (IsActive ? _activeSeconds : _pauseSeconds);

    private readonly int _activeSeconds = FunctionUtils.GetIntValue(FunctionIdDef.ScratcherDisappearTime),
        _pauseSeconds = FunctionUtils.GetIntValue(FunctionIdDef.ScratcherRefreshTime);

    /// <summary>Advances to the period that contains this time, however many periods have passed.</summary>
    public void Advance(long now)
    {
        ContinueTime = now - (now - ContinueTime) % (_activeSeconds + _pauseSeconds);
        if (now >= EndTime)
            (ContinueTime, Status) = (EndTime, IsActive ? EmActionShopCardStatus.Cooldown : EmActionShopCardStatus.Active);
    }
}
