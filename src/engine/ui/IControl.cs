namespace vrk.engine.ui;

/// <summary>Something that the player uses with a pointer: all of its rectangle meets pointers, even where nothing shows.</summary>
internal interface IControl;
