namespace Game.Config;

public interface IDataReader
{
    /// <summary>A whole file; an error when there is none.</summary>
    ReadOnlyMemory<byte> ReadBytes(string path);
}
