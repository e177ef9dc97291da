using System.Diagnostics.CodeAnalysis;
using Game;
using XlsxConvert.Auto.ErrorMsg;

namespace Hotfix.Common.Utils;

public static class ErrorMessageUtils
{
    /// <summary>Gets the text id for an error code of the server.</summary>
    public static bool GetErrorMessage(int errorId, [NotNullWhen(true)] out string? message)
    {
        var tables = GameApp.Instance().GetConfigReader();
        message = tables.TryGetRecord<ErrorMsg_Error_Record>("ErrorId", errorId, out var row) ? row.ErrorDescription : null;
        return message != null;
    }
}
