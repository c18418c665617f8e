namespace Tomoshibi.Engine;

/// <summary>Rewrites the mesh of the <see cref="Graphic"/> on the same object each time it is made, in the order of the components.</summary>
public abstract class MeshEffect : Component
{
    protected internal abstract void Modify(QuadMesh mesh);
    /// <summary>The mesh is rewritten whether the component is enabled or not.</summary>
    protected internal virtual bool WorksDisabled => false;
    protected internal override void OnEnable() => Changed();
    protected internal override void OnDisable() => Changed();
    protected void Changed() => Get<Graphic>()?.Changed();
}
