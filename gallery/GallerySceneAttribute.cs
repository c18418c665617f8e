namespace Tomoshibi.Gallery;

/// <summary>The method builds a scene of the gallery.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GallerySceneAttribute : Attribute;
