namespace GameEngine;

/// <summary>
/// The format of built content on disk. The build and the game share the classes that write and read it:
/// <see cref="PackWriter"/> and <see cref="PackReader"/>, and the <c>Write</c> and <c>Read</c> of each record.
/// <code>
/// assets.pack     all that is small, read at once when the game starts
///   int           Magic
///   int           Version; content of another version must be built again
///   texts         a count, then each text once; everything below names texts by their number
///   pages         a count, then each PageRecord
///   sprites       a count, then asset path and SpriteRecord
///   sounds        a count, then asset path, file name and number of variants
///   files         a count, then asset path, kind (FileKind), start and length; the start counts from the end of this list
///   the files     bytes as they were, or a tree of TemplateNode
///   digest        SHA-256 of all before it
/// pages/*.page    the stripes of one atlas page, one after the other, each packed with LZ4 by itself
/// sounds/*.qoa    one variant of a sound
/// </code>
/// Pages and sounds are named after what they were made from, so a file never changes once it has its name.
/// Only assets.pack does, and it is replaced in one step.
/// </summary>
public static class ContentFormat
{
    public const int Magic = 0x4b434150;
    public const int Version = 1;
    public const string IndexFile = "assets.pack";
    public const string PageFolder = "pages";
    public const string SoundFolder = "sounds";

    /// <summary>The prefix of asset paths; the rest is the path below the content folder.</summary>
    public const string AssetRoot = "Assets/Bundles/";
}
