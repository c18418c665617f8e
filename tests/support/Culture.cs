using System.Globalization;

namespace Tomoshibi.Tests;

/// <summary>Runs a test as on a device with other number and date formats.</summary>
sealed class Culture : IDisposable
{
    readonly CultureInfo m_Before = CultureInfo.CurrentCulture;

    public Culture(string name) => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(name);

    public void Dispose() => CultureInfo.CurrentCulture = m_Before;
}
