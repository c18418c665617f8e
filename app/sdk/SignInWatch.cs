using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>Looks once a frame whether a sign-in in the browser has ended.</summary>
sealed class SignInWatch : Component
{
    static SignInWatch? instance;
    Func<bool>? look;

    public static void Watch(Func<bool> look)
    {
        if (instance == null)
        {
            instance = new Node("SignInWatch").Add<SignInWatch>();
            Scenes.Keep(instance.Node);
        }
        instance!.look = look;
    }

    public static void Stop()
    {
        if (instance != null)
            instance!.look = null;
    }

    protected override void Update()
    {
        if (look is not null && !look())
            look = null;
    }
}
