/*
 * Reads whole files in one blocking call and tells whether a file exists.
 */
namespace Ostrel.Core.FileReaders;

public interface IFileReader
{
    byte[] ReadAllBytes(string path);

    /// <summary>Texts are never encrypted.</summary>
    string ReadAllText(string path);

    bool FileExist(string path);
}
