/*
 * Selects the service that CryptoService creates.
 */
namespace Ostrel.Core.Crypto;

public enum CryptoType
{
    Plain = 0,
    Xor = 1,
}
