/*
 * Separates loading the config tables from handing out their reader.
 */
namespace Game.Config;

public interface IConfigReaderInitializer
{
    void LoadAllConfigs();
    IConfigReader GetReader();
}
