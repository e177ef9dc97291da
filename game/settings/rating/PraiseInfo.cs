using XlsxConvert.Auto.CommentConf;

namespace Hotfix.Game.Modules;

/// <summary>One moment at which the game may ask for a rating.</summary>
public sealed class PraiseInfo(CommentConf_Comment_Record config)
{
    public CommentConf_Comment_Record Config { get; } = config;

    /// <summary>True once the moment has come, whether or not the game asked.</summary>
    public bool State { get; set; }
}
