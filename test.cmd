@echo off
cd /d "%~dp0"
dotnet build Tomoshibi.slnx -c Release -p:Checks=true -v quiet -nologo || exit /b 1
dotnet test tests -c Release --no-build --nologo %*
