using vrk.core.endorsement;

namespace vantrel.navigation;

/// <summary>Asks the <see cref="SceneChangeHandler"/>s of the loaded scenes whether the player may leave.</summary>
public sealed class SceneChangeEndorser : SubscribableEndorser<SceneChangeRequest>;
