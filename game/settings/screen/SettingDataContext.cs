using GameEngine;

namespace Hotfix.Game.UI.Setting;

/// <summary>Where the bubble of a secret word appears, and where its flights begin.</summary>
public sealed record SettingDataContext(Transform BubblePos, Transform EffectPos);
