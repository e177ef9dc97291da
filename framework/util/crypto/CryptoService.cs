/*
 * Hands out crypto services from one pool per concrete class and takes them back.
 * CreateCryptoService picks the pool by the enum value, and DestroyCryptoService finds it again by
 * the object's class, so a new kind of service needs a case in both. The services keep no state
 * between calls, since each call brings its own key.
 */
using Ostrel.Core.Base;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Crypto;

/// <summary>Services are pooled: return what <see cref="CreateCryptoService"/> gives through <see cref="DestroyCryptoService"/>.</summary>
public abstract class CryptoService : BaseObject, ICryptoService
{
    public static CryptoService CreateCryptoService(CryptoType type)
    {
        // An unknown type throws here, before anything is taken from a pool.
        CryptoService service = type switch
        {
            CryptoType.Plain => ObjectPool<PlainCryptoService>.Shared.Get(),
            CryptoType.Xor => ObjectPool<XorCryptoService>.Shared.Get(),
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
        service.Create();
        return service;
    }

    public static void DestroyCryptoService(CryptoService cryptoService)
    {
        // The service is destroyed before it goes back, because from then on another caller may
        // get it and call Create on it.
        cryptoService.Destroy();
        switch (cryptoService)
        {
            // The pools are typed by concrete class, so the service must be matched to its own
            // class first.
            case PlainCryptoService plain:
                ObjectPool<PlainCryptoService>.Shared.Return(plain);
                break;
            case XorCryptoService xor:
                ObjectPool<XorCryptoService>.Shared.Return(xor);
                break;
            default:
                throw new ArgumentOutOfRangeException(cryptoService.GetType().FullName);
        }
    }

    public abstract void Encrypt(byte[] input, byte[] output, byte[] key, int keyLength);
    public abstract void Decrypt(byte[] input, byte[] output, byte[] key, int keyLength);
    public abstract void Encrypt(Stream input, Stream output, byte[] key, int keyLength);
    public abstract void Decrypt(Stream input, Stream output, byte[] key, int keyLength);

    protected override void OnCreate() { }

    protected override void OnDestroy() { }
}
