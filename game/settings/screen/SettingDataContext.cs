using GameEngine;

namespace Hotfix.Game.UI.Setting;

/// <summary>Where the reward bubble of an invite code appears, and where its fly effects start.</summary>
public sealed record SettingDataContext(Transform BubblePos, Transform EffectPos);
