using GameEngine;
using XlsxConvert.Auto.HandbookConf;

namespace Hotfix.Game.UI.Album;

/// <summary>The open context of an album page: one entry for a goods list, or the ids of several entries for the islanders.</summary>
/// <param name="Type">The tab's type, which is its album type minus one.</param>
public readonly record struct PhotoContext(
    RectTransform RootTransform,
    HandbookConf_Handbook_Record? DataConfig,
    List<int>? DataList,
    int Type
);
