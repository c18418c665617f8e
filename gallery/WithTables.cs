using System.Collections;

namespace Tomoshibi.Gallery;

/// <summary>Begins when the stand-in has sent all tables.</summary>
sealed class WithTables : Component
{
    public Action Ready = null!;

    protected override void Start() => StartRoutine(Run());

    IEnumerator Run()
    {
        yield return LoaderScenes.LoadTables();
        Ready();
    }
}
