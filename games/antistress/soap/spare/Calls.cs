namespace Tessarine.Games.Antistress.Soap;

public static class SoapCalls
{
    /// <summary>For a view that moves: at 1 the knife rests, at anything else it can be taken again after a moment.</summary>
    public static void CamMoving(this SoapCuttingController soap, int moves)
    {
        if (moves == 1) soap.isCamMove = true;
        else soap.Call(() => soap.isCamMove = false, SoapCuttingController.NextAfter);
    }
}
