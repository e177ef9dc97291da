/*
 * Collects the timings, scales and colours of the story player, and the map through which
 * PENCharacterEnter turns a row's position number into a stage slot. That number is the second of
 * the row's parameters: "7|3|1" gives position 3, which is LeftRight. A number without an entry is
 * logged there and replaced by LeftMiddle.
 */
using System.Numerics;
using GameEngine;

namespace Hotfix.Common.Constant;

/// <summary>Constants of the story player. Durations are in seconds.</summary>
public static class PlotDef
{
    public const float CharacterEnterOffset = 400;
    public const float CharacterEnterDuration = .8f;
    public const float CharacterLeaveDuration = .2f;
    /// <summary>
    /// PlotPanel.FadeOut uses this for both the background and the shade, so they vanish together.
    /// </summary>
    public const float StageClearDuration = .2f;

    /// <summary>Seconds per letter of a spoken line.</summary>
    public const float CharacterChatSpeed = .03f;
    public const float CharacterBackScaleDuration = .1f;
    public const float CharacterPositionExchangeDuration = .1f;
    public const float ForwardTimeScale = 10;

    public const string DefaultCharacter = "PlotNPC_1.prefab";
    public const string DefaultCharacterInstanceName = "PlotCharacter";

    public static readonly Vector3 CharacterScaleHighlight = Vector3.One;
    /// <summary>
    /// Width and height shrink to 80%, while z keeps its full scale.
    /// </summary>
    public static readonly Vector3 CharacterScaleDarken = new(.8f, .8f, 1);
    public static readonly Color CharacterColorHighlight = Color.White;
    public static readonly Color CharacterColorDarken = new(.4f, .4f, .4f);

    /// <summary>The stage slot for each position number of the story table.</summary>
    public static readonly IReadOnlyDictionary<int, PlotCharacterPosition> ConfigPositionToCharacterPosition = new Dictionary<
        int,
        PlotCharacterPosition
    >
    {
        [1] = PlotCharacterPosition.LeftMiddle,
        [2] = PlotCharacterPosition.RightMiddle,
        [3] = PlotCharacterPosition.LeftRight,
        [4] = PlotCharacterPosition.RightLeft,
        [5] = PlotCharacterPosition.LeftLeft,
        [6] = PlotCharacterPosition.RightRight,
    };
}
