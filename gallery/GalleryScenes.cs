using System.Reflection;

namespace Tomoshibi.Gallery;

/// <summary>Small scenes that show one thing of the engine each: <c>./play --scene Gallery/NAME</c>.</summary>
public static class GalleryScenes
{
    /// <summary>Every static method marked <see cref="GallerySceneAttribute"/> becomes a scene under its name.</summary>
    public static void Define()
    {
        foreach (var type in typeof(GalleryScenes).Assembly.GetTypes())
            foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public))
                if (method.IsDefined(typeof(GallerySceneAttribute)))
                    Scenes.Define($"Gallery/{method.Name}", method.CreateDelegate<Action>());
    }
}
