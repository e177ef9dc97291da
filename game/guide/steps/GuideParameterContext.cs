namespace Hotfix.Game.Guide;

/// <summary>What a step opens its overlay with.</summary>
/// <param name="FinishGuideAction">Lets the overlay end its step.</param>
public sealed record GuideParameterContext(int GuideGroupId, int GuideStepId, Action? FinishGuideAction);
