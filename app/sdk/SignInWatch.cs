using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>Looks once a frame whether a sign-in in the browser has ended, for as long as the look answers true.</summary>
sealed class SignInWatch : Component
{
    static SignInWatch? instance;
    static Func<bool>? look;

    public static Func<bool>? Look
    {
        set
        {
            look = value;
            if (value is null || instance != null)
                return;
            instance = new Node(nameof(SignInWatch)).Add<SignInWatch>();
            Scenes.Keep(instance.Node);
        }
    }

    protected override void Update()
    {
        if (look is { } ask && !ask())
            look = null;
    }
}
