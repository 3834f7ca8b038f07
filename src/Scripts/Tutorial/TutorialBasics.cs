namespace Quillmoor.Scripts;

public static class TutorialBasics
{
    /// <summary>The first lesson is over, in whichever variant this player got it.</summary>
    public static bool KnowsTheBasics(this TutorialsManager tutorials) =>
        tutorials.IsTutorialComplete(tutorials.GetAlternativeTypeTutorialIsExist(eTutorialType.Base));
}
