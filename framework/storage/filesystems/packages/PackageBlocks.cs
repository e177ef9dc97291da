using System.Buffers.Binary;
using Ostrel.Core.Compress;
using Ostrel.Core.Compress.Services;
using Ostrel.Core.Crypto;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.FileSystems;

/// <summary>Turns a file into the stored bytes of a block, first scrambled and then compressed, and back.</summary>
internal static class PackageBlocks
{
    /// <summary>Makes a new block from the rest of the stream. It is compressed only if that makes it shorter.</summary>
    public static PackageBlockInfo CalculateBlockInfo(Stream stream, long encryptType, long encryptKey, long compressType)
    {
        var content = new MemoryStream();
        stream.CopyTo(content);
        byte[] bytes = content.ToArray();
        var block = new PackageBlockInfo { OriginalSize = bytes.Length, OpFlags = BlockOpFlags.New };
        if (encryptType != 0)
        {
            Scramble(bytes, encryptType, encryptKey, reverse: false);
            block = block with { Flags = encryptType, EncryptKey = encryptKey };
        }
        if (compressType != 0)
        {
            byte[] compressed = CompressBytes(bytes, compressType);
            if (compressed.Length < bytes.Length)
                (bytes, block) = (compressed, block with { Flags = block.Flags | compressType });
            else
                Logger.Info(
                    "Size({0:n0} bytes) greater than origin({1:n0} bytes) after compressed, discard this operation.",
                    compressed.Length,
                    bytes.Length
                );
        }
        return block with { CompressedSize = bytes.Length, RawData = bytes };
    }

    /// <summary>The content of a block, in a buffer that the caller returns to <see cref="BufferPool.Shared"/>.</summary>
    public static ArraySegment<byte> Read(PackageVirtualFileSystemStream package, PackageBlockInfo block)
    {
        var bytes = ReadStored(package, block);
        try
        {
            if (block.Has(BlockFlags.BlockCompressed))
            {
                var stored = bytes;
                bytes = Decompress(stored, block);
                BufferPool.Shared.Return(stored.Array!);
            }
            if (bytes.Count < block.OriginalSize)
                throw new PackageStreamDataLengthMismatchException(bytes.Count, block.OriginalSize);
            bytes = bytes[..(int)block.OriginalSize];
            if (block.Has(BlockFlags.BlockEncrypted))
                Scramble(bytes, block.Flags & BlockFlags.BlockEncrypted, block.EncryptKey, reverse: true);
            return bytes;
        }
        catch
        {
            BufferPool.Shared.Return(bytes.Array!);
            throw;
        }
    }

    private static ArraySegment<byte> ReadStored(PackageVirtualFileSystemStream package, PackageBlockInfo block)
    {
        package.Lock();
        try
        {
            int size = ValidateBlock(block, package.Length);
            package.Position = block.Offset;
            byte[] buffer = BufferPool.Shared.Rent(size);
            return new(buffer, 0, package.ReadAtLeast(buffer.AsSpan(0, size), size, throwOnEndOfStream: false));
        }
        finally
        {
            package.Unlock();
        }
    }

    /// <summary>Checks a table entry against the package and returns the number of stored bytes.</summary>
    private static int ValidateBlock(PackageBlockInfo block, long packageLength)
    {
        if (!block.Has(BlockFlags.BlockExists))
            throw new PackageBlockDisposedException();
        if (block.Offset < PackageHeader.Size)
            throw new PackageBlockOffsetErrorException(block.Offset, PackageHeader.Size);
        if (block.OriginalSize < 0 || block.CompressedSize < 0)
            throw new PackageFileSystemBlockTableDataErrorException();
        long stored = block.Has(BlockFlags.BlockCompressed) ? block.CompressedSize : block.OriginalSize;
        if (stored > packageLength - block.Offset)
            throw new PackageStreamDataErrorException(packageLength, block.Offset + stored);
        long largest = Math.Max(block.OriginalSize, block.CompressedSize);
        return largest > int.MaxValue ? throw new PackageBlockDataSizeTooLargeException(largest) : (int)stored;
    }

    private static CompressType CompressTypeOf(long flags) => (CompressType)(flags >> 8);

    private static byte[] CompressBytes(byte[] bytes, long compressType)
    {
        var compressed = new MemoryStream();
        var service = CompressService.CreateCompressService(CompressTypeOf(compressType));
        service.Compress(new MemoryStream(bytes), compressed);
        CompressService.DestroyCompressService(service);
        return compressed.ToArray();
    }

    private static ArraySegment<byte> Decompress(ArraySegment<byte> stored, PackageBlockInfo block) =>
        DecodedBlock.Decompress(
            CompressTypeOf(block.Flags & BlockFlags.BlockCompressed),
            stored,
            (int)block.OriginalSize,
            BufferPool.Shared,
            static error => new PackageBlockDamagedException(error)
        );

    /// <summary>Works in place, which is safe because a crypto service reads each byte before it writes it.</summary>
    private static void Scramble(ArraySegment<byte> bytes, long encryptType, long encryptKey, bool reverse)
    {
        byte[] key = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(key, encryptKey);
        var input = new MemoryStream(bytes.Array!, bytes.Offset, bytes.Count);
        var output = new MemoryStream(bytes.Array!, bytes.Offset, bytes.Count);
        var service = CryptoService.CreateCryptoService((CryptoType)(encryptType >> 12));
        if (reverse)
            service.Decrypt(input, output, key, key.Length);
        else
            service.Encrypt(input, output, key, key.Length);
        CryptoService.DestroyCryptoService(service);
    }
}
