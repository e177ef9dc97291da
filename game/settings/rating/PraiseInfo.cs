using XlsxConvert.Auto.CommentConf;

namespace Hotfix.Game.Modules;

/// <summary>One occasion on which the game may ask for a rating.</summary>
public sealed class PraiseInfo(CommentConf_Comment_Record config)
{
    public CommentConf_Comment_Record Config { get; } = config;

    /// <summary>True once the occasion has come, whether or not the dialog opened.</summary>
    public bool State { get; set; }
}
