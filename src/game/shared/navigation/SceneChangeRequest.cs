using vrk.core.endorsement;

namespace vantrel.navigation;

/// <summary>May the player leave this screen?</summary>
public sealed class SceneChangeRequest : Request;
