namespace vrk.engine.content;

/// <summary>
/// Something that lives outside scenes and is loaded by name, see <see cref="Resources"/>. A subclass with authored
/// members can be written as a data file, whose root element is the name of the class.
/// </summary>
public abstract class Asset : EngineObject
{
    public override string Name { get; set; } = "";

    /// <summary>Frees what the garbage collector does not see. Called once, when the asset is unloaded or destroyed.</summary>
    protected internal virtual void OnUnloaded()
    {
    }
}
