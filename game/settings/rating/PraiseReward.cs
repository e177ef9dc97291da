using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>
/// A pending rating reward and the world position where its fly effect starts. <see cref="PraiseInfoDef"/> has the types.
/// </summary>
public sealed record PraiseReward(int Type, int Count, Vector3 RewardTransform);
