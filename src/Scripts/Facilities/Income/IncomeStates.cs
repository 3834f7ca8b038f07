namespace Quillmoor.Scripts;

/// <summary>What a bubble shows.</summary>
public interface IIncomeGenerationState
{
    void OnStateEnter(IncomeGenerationComponent bubble);
}

/// <summary>A row of seats with guests in it: the money if there is some, else how far the next is.</summary>
public class ActivateViewState : IIncomeGenerationState
{
    public void OnStateEnter(IncomeGenerationComponent bubble)
    {
        if (CanShowIncomeView(bubble))
            Show(bubble);
    }

    protected virtual bool CanShowIncomeView(IncomeGenerationComponent bubble) => SeatsStrategy.AreUsed(bubble.Args.Seats);

    protected virtual void Show(IncomeGenerationComponent bubble)
    {
        if (bubble.HasIncome)
            bubble.ShowCollectButton();
        else
            bubble.ShowBadge(withProgress: true);
    }
}

/// <summary>Money waits at a facility that has the crew it needs.</summary>
public class ActiveIdleViewState : ActivateViewState
{
    protected override bool CanShowIncomeView(IncomeGenerationComponent bubble) => bubble.FacilityData.IsStaffed();

    protected override void Show(IncomeGenerationComponent bubble) => bubble.ShowCollectButton();
}

/// <summary>Slot machines earn without crew.</summary>
public sealed class ActiveIdleCasinoViewState : ActiveIdleViewState
{
    protected override bool CanShowIncomeView(IncomeGenerationComponent bubble) => true;
}

/// <summary>It collects by itself.</summary>
public sealed class ActiveAutocollectViewState : ActivateViewState
{
    protected override bool CanShowIncomeView(IncomeGenerationComponent bubble) => !IsRow(bubble) || base.CanShowIncomeView(bubble);

    protected override void Show(IncomeGenerationComponent bubble) => bubble.ShowBadge(withProgress: IsRow(bubble));

    private static bool IsRow(IncomeGenerationComponent bubble) => bubble.FacilityData.FacilityType == eFacilityType.Seats;
}

/// <summary>A row has earned once more.</summary>
public sealed class ReadyToCollectState(bool skipUI) : IIncomeGenerationState
{
    public void OnStateEnter(IncomeGenerationComponent bubble)
    {
        if (bubble.HasIncome && !skipUI)
            bubble.ShowCollectButton();
    }
}

/// <summary>Nothing to collect: the bubble goes at once, or shrinks away below the amount that rises from it.</summary>
public sealed class DeactivateViewState(bool quickHide = true) : IIncomeGenerationState
{
    public void OnStateEnter(IncomeGenerationComponent bubble)
    {
        bubble.CanCollect = false;
        if (quickHide)
            bubble.QuickHide();
        else
            bubble.HideWithScale();
    }
}

/// <summary>Out of sight, with what it holds.</summary>
public sealed class HideViewState : IIncomeGenerationState
{
    public void OnStateEnter(IncomeGenerationComponent bubble) => bubble.QuickHide();
}

/// <summary>Between flights: what was not collected is lost.</summary>
public sealed class IncomeResetState : IIncomeGenerationState
{
    public void OnStateEnter(IncomeGenerationComponent bubble)
    {
        bubble.Strategy?.OnResetIncome();
        bubble.QuickHide();
    }
}
