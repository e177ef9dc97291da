using GameEngine;
using XlsxConvert.Auto.HandbookConf;

namespace Hotfix.Game.UI.Album;

/// <summary>What a part of an album page is opened with: one entry for a goods list, the ids of several for the islanders.</summary>
/// <param name="Type">The tab's type, which is its album type minus one.</param>
public readonly record struct PhotoContext(
    RectTransform RootTransform,
    HandbookConf_Handbook_Record? DataConfig,
    List<int>? DataList,
    int Type
);
