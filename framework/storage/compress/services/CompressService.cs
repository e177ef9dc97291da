/*
 * Hands out codec services from one pool per concrete type and takes them back. A caller creates a
 * service for a CompressType, runs Compress or Decompress on it and then destroys it, which ends
 * its use and makes the instance available again. The codecs supply the overloads with progress,
 * and the shorter ones forward to them.
 */
using Ostrel.Core.Base;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Compress.Services;

/// <summary>
/// Services are pooled: return what <see cref="CreateCompressService"/> gives through <see cref="DestroyCompressService"/>. A service is
/// not thread-safe.
/// </summary>
public abstract class CompressService : BaseObject<CompressServiceOptions?>, ICompressService
{
    protected const int ChunkSize = 81920;

    public CompressServiceOptions? Options { get; protected set; }

    public static CompressService CreateCompressService(CompressType type, CompressServiceOptions? options = null)
    {
        // A new codec needs a case here and in DestroyCompressService. An unknown type throws
        // before any pool is touched.
        CompressService service = type switch
        {
            CompressType.LZMA => ObjectPool<LZMACompressService>.Shared.Get(),
            CompressType.LZ4 => ObjectPool<LZ4CompressService>.Shared.Get(),
            CompressType.ZStd => ObjectPool<ZStdCompressService>.Shared.Get(),
            CompressType.Zlib => ObjectPool<ZlibCompressService>.Shared.Get(),
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
        // A pooled instance may come from an earlier use, so it is set up again with this caller's
        // options.
        service.Create(options);
        return service;
    }

    public static void DestroyCompressService(CompressService service)
    {
        // Must precede the return to the pool, because another thread may take the instance as
        // soon as it is there. The caller must not use the service afterwards.
        service.Destroy();
        // Chooses by the concrete class, since each pool holds one type and the CompressType is
        // not kept here.
        switch (service)
        {
            case LZMACompressService lzma:
                ObjectPool<LZMACompressService>.Shared.Return(lzma);
                break;
            case LZ4CompressService lz4:
                ObjectPool<LZ4CompressService>.Shared.Return(lz4);
                break;
            case ZStdCompressService zstd:
                ObjectPool<ZStdCompressService>.Shared.Return(zstd);
                break;
            case ZlibCompressService zlib:
                ObjectPool<ZlibCompressService>.Shared.Return(zlib);
                break;
            default:
                throw new ArgumentOutOfRangeException(service.GetType().FullName);
        }
    }

    public virtual void Compress(Stream input, Stream output) => Compress(input, output, null);

    /// <summary>
    /// An implementation must accept a null onProgress, which the shorter overload passes.
    /// </summary>
    public abstract void Compress(Stream input, Stream output, Action<long, long>? onProgress);

    public virtual void Decompress(Stream input, Stream output) => Decompress(input, output, null);

    /// <summary>
    /// The output may be a DecodedBlock, which can neither seek nor tell its length and throws once
    /// its limit is exceeded. An implementation may therefore only write forward.
    /// </summary>
    public abstract void Decompress(Stream input, Stream output, Action<long, long>? onProgress);

    /// <summary>
    /// Overwrites the options of the last use even with null, which stands for the codec's
    /// defaults.
    /// </summary>
    protected override void OnCreate(CompressServiceOptions? options) => Options = options;

    protected override void OnDestroy() { }
}
