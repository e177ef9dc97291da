namespace Game.Config;

public interface IDataReader
{
    /// <summary>Reads a whole file; throws when it does not exist.</summary>
    ReadOnlyMemory<byte> ReadBytes(string path);
}
