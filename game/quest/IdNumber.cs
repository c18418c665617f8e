using System.Globalization;

namespace Tomoshibi;

/// <summary>The number in an id such as "q00012" or "ev170501"; 0 when there is none.</summary>
static class IdNumber
{
    public static int Of(string id, int letters = 1) =>
        id.Length > letters && int.TryParse(id.AsSpan(letters), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
