namespace vrk.engine.content;

/// <summary>
/// Something that is loaded by name and lives outside scenes. Subclasses with authored members can be written as data
/// files, whose root element is the class's name.
/// </summary>
public abstract class Asset : EngineObject
{
    public override string Name { get; set; } = "";
}
