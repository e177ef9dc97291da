/*
 * Gives streams over shipped files their own type, with all behaviour inherited.
 */
namespace Ostrel.Core.FileSystems.StreamingAssets;

public class SAStandardVirtualFileStream(Stream fileStream) : StandardVirtualFileStream(fileStream);
