using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>The thanks for an answer, and the point of the world from which they fly. The type is one of <see cref="PraiseInfoDef"/>.</summary>
public sealed record PraiseReward(int Type, int Count, Vector3 RewardTransform);
