namespace Quillmoor.Scripts;

/// <summary>The inside that is shown gives way to another place.</summary>
public sealed class DestroyAirplane : Signal;

/// <summary>Another airplane is shown from now on.</summary>
public sealed class OnAirplaneSwitched : Signal;

/// <summary>All are on board, and the airplane that is shown begins to roll.</summary>
public sealed class StartTakOffAnimation : Signal;
